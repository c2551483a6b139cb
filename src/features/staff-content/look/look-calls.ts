/*
 * Wraps the staff API's look calls in `withToken`: one reads the whole look, the others each save
 * a part of it.
 */
import { staffApi, withToken } from '@/features/staff/api/staff-call';

export const fetchLook = withToken(staffApi.look);

export const saveLook = {
  home: withToken(staffApi.lookHome),
  homeBike: withToken(staffApi.lookHomeBike),
  bike: withToken(staffApi.lookBike),
  social: withToken(staffApi.lookSocial),
  story: withToken(staffApi.lookStory),
  storyHidden: withToken(staffApi.lookStoryHidden),
};
