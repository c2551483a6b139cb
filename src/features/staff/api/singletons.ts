/*
 * Binds the staff calls to the shared `request` once, at module load.
 */
import { request } from '@/core/http/request';
import { createStaffApi } from './api';

export const staffApi = createStaffApi(request);
