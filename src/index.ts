import '@expo/metro-runtime';
import 'expo-router/entry';
