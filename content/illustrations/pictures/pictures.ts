import { scenes as pictures } from '../../art/scenes';

/** They are looked at for a moment each. */
export const resolution = 1.25;
export { pictures };
