/*
 * Binds the location question to the app's storage and to Expo's foreground permission, which is
 * read for the check and requested by a separate call.
 */
import { getForegroundPermissionsAsync, requestForegroundPermissionsAsync } from 'expo-location';
import { quietly } from '@/core/quietly';
import { defaultStorage } from '@/platform/storage/storage';
import { createGeoAsk } from './geo-ask';

export const geoAskPending = createGeoAsk({
  storage: defaultStorage,
  readPermission: getForegroundPermissionsAsync,
});

/** The SOS call reads the answer later. */
export const requestGeoPermission = () => void quietly(requestForegroundPermissionsAsync);
