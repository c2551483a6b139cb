import { request } from '@/core/http/request';
import { createWorkshopStaffApi } from './floor-api';

/** The rider's wallet reads its fines here, so this file imports nothing of the staff's. */
export const workshopApi = createWorkshopStaffApi(request);
