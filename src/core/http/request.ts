import { API_URL } from '@/config';
import { createApiClient } from './api-client';

/** The app's one way to the park's server. */
export const request = createApiClient({ baseUrl: API_URL });
