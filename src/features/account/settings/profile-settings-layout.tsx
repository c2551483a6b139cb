export { Slot as ProfileSettingsLayout } from 'expo-router';
