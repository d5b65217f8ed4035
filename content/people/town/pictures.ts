import { townFigures } from '../figures';

export const resolution = 1;
export const pictures = townFigures();
