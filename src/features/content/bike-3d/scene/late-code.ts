// All that needs three. Only `use3d` asks for it, and by one `import()`: what two of them share,
// the bundler moves into the file that every screen waits for.
import emblem from '../../../../../assets/models/tavo-emblem.glb';
import { loadModel } from './loaders';

export { BikeCanvas } from './bike-canvas';
export { EmblemCanvas } from './emblem-canvas';
export { loadBike } from './loaders';

export const loadEmblem = () => loadModel(emblem);
