/** Registers all prefabs of the game: every file named `*.prefab.ts`, in any folder. */
import.meta.glob('../**/*.prefab.ts', { eager: true });
