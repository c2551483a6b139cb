import '@expo/metro-runtime';
// Before the router: Android may start the app for a background task alone.
import './features/push/registration/at-process-start';
import 'expo-router/entry';
