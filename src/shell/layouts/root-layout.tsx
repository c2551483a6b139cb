export { Slot as RootLayout } from 'expo-router';
