// A browser's touches need no root to come through.
export { View as GestureRoot } from 'react-native';
