export { ru } from './ru';
