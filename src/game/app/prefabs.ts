/** Makes all prefabs of the game known: every file named `*.prefab.ts`, wherever it stands. */
import.meta.glob('../**/*.prefab.ts', { eager: true });
