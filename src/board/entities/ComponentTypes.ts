/**
 * The class of each component by its key. The file of each component adds its own:
 *
 *     declare module '../entities/ComponentTypes' {
 *       interface ComponentTypes {
 *         drag: DragComponent;
 *       }
 *     }
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type -- the components fill it
export interface ComponentTypes {}

export type ComponentKey = keyof ComponentTypes;
