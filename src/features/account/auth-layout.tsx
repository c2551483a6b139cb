export { Slot as AuthLayout } from 'expo-router';
