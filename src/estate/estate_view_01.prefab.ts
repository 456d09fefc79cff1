import { stagePrefab } from './stage/stage.ts';

export default stagePrefab(1);
