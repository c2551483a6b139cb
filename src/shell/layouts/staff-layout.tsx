export { Slot as StaffLayout } from 'expo-router';
