/**
 * Holds the look's endpoint paths: one for the public catalogue, the others under `/admin/look`.
 */
export const LOOK_PATHS = {
  public: '/catalog/look',
  admin: '/admin/look',
  home: '/admin/look/home',
  homeBike: '/admin/look/home-bike',
  bike: '/admin/look/bike',
  social: '/admin/look/social',
  story: '/admin/look/story',
  storyHidden: '/admin/look/story-hidden',
} as const;
