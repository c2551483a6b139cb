export { Slot as TabsLayout } from 'expo-router';
