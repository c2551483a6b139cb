import '@expo/metro-runtime';
// Background tasks are defined above this line: Android may start the app for one of them alone.
import 'expo-router/entry';
