/*
 * Joins the referral routes and seed with two hooks: one links invited newcomers, the other clears
 * up after a forgotten account.
 */
import type { Area } from '../../area';
import { inviteRoutes } from './invite-routes';
import { linkRoutes } from './link-routes';
import { forgetReferrals, linkInvited } from './records';
import { seedReferrals } from './seeds';

export const referrals = {
  routes: [linkRoutes, inviteRoutes],
  seed: seedReferrals,
  welcome: linkInvited,
  forget: forgetReferrals,
} satisfies Area;
