/*
 * Gathers the text groups of the section files into one object, which `ru` then merges with the
 * staff texts. One section file may supply several groups, and the grouping by file is lost here:
 * readers see only the name of the group, as in `ru.rent.toIn`. Most groups mix fixed strings with
 * functions that take values already formatted by the caller.
 */
import { bikeEquipment } from './sections/bike-equipment';
import { bonuses, quests } from './sections/bonuses';
import { moreBike, orders226, orderTimeline, u9 } from './sections/bookings';
import {
  battery8,
  clientWave3,
  discount10,
  orderAh10,
  orders,
  picker10,
  picker5,
  stock11,
} from './sections/catalog';
import { chatView, staffBatchChat } from './sections/chat';
import { clubCard } from './sections/club-card';
import { common, lists220, roles, tabs } from './sections/common';
import {
  consent208,
  consent226,
  consent228,
  consent229,
  consentSmsWorkshop,
} from './sections/consent';
import { errors } from './sections/errors';
import { home } from './sections/home';
import {
  notificationRecords,
  notifications,
  push208,
  staffPushSettings,
} from './sections/notifications';
import { devices, profile, profileSettings, social } from './sections/profile';
import { push220, push225, push226, push228 } from './sections/push-help';
import { prices5, rent } from './sections/rent';
import { batch227, r2210, rent208, rents221 } from './sections/rent-records';
import { auth, intro, login7, staff7 } from './sections/sign-in';
import { clientFix5, sos } from './sections/sos';
import { stories, stories2212 } from './sections/stories';
import { offline, update225 } from './sections/update';
import { waitlist } from './sections/waitlist';
import { wallet, walletMap } from './sections/wallet';
import { buyout226, weekly221 } from './sections/weekly-rent';
import { ticketTimeline, workshop } from './sections/workshop-booking';

/**
 * Shorthand keys make the name of each export part of the path that screens and tests use, so
 * renaming an export changes `ru.<name>` as well. Names must also stay distinct from the keys of
 * `staffTexts`: `ru` spreads that object second, so a staff group of the same name would replace
 * the whole rider group, not merge with it. The groups are held by reference, so `common` or
 * `auth` here is the same object that the first screen's smaller `ru` holds.
 */
export const riderTexts = {
  common,
  tabs,
  roles,
  errors,
  lists220,

  auth,
  login7,
  intro,
  staff7,
  profile,
  profileSettings,
  devices,
  social,
  consentSmsWorkshop,
  consent208,
  consent226,
  consent228,
  consent229,
  clubCard,

  home,
  bikeEquipment,
  stories,
  stories2212,
  bonuses,
  quests,

  orders,
  picker5,
  picker10,
  battery8,
  orderAh10,
  stock11,
  discount10,
  clientWave3,
  orders226,
  orderTimeline,
  moreBike,
  u9,
  waitlist,

  rent,
  prices5,
  weekly221,
  buyout226,
  r2210,
  batch227,
  rent208,
  rents221,
  wallet,
  walletMap,

  workshop,
  ticketTimeline,
  sos,
  clientFix5,
  staffBatchChat,
  chatView,

  notifications,
  notificationRecords,
  push208,
  push220,
  push225,
  push226,
  push228,
  staffPushSettings,
  update225,
  offline,
};
