export { Slot as AppLayout } from 'expo-router';
