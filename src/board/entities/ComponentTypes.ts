import type { GridComponent } from '../components/GridComponent';
import type { InputComponent } from '../components/InputComponent';
import type { SizeComponent } from '../components/SizeComponent';
import type { StateComponent } from '../components/StateComponent';

/** Which class stands under which key on an entity. A registry of components is checked against this table. */
export interface ComponentTypes {
  input: InputComponent;
  size: SizeComponent;
  state: StateComponent;
  tiles: GridComponent;
}

export type ComponentKey = keyof ComponentTypes;
