/*
 * Lets staff with the viewFinance right list the technicians' quiet-hours settings and switch them
 * one at a time. Both routes start from the same list of technicians and answer in the same shape.
 */
import { STAFF_PUSH_SETTINGS_PATH } from '@tavo/contract/deposits';
import {
  StaffPushSetting,
  StaffPushSettingPatch,
  StaffPushSettings,
} from '@tavo/contract/schemas/deposits';
import { IdParams } from '@tavo/contract/schemas/staff-riders';
import type { Routes } from '../../area';
import { isStaff, type Staff } from '../../records/accounts';
import { staffOf } from '../../server/guard';
import { found } from '../../server/refusal';

/**
 * Quiet hours count as off for a technician who has no setting yet.
 */
const settingOf = ({ id, staff }: Staff): StaffPushSetting => ({
  riderId: id,
  name: staff.name,
  quietHoursEnabled: staff.quietHours ?? false,
});

export const quietHoursRoutes: Routes = (app, park) => {
  // A function and not a ready list, so that each request sees the accounts and roles as they are
  // then.
  const technicians = () =>
    park.accounts
      .all()
      .filter(isStaff)
      .filter(({ staff }) => staff.role === 'technician');

  app.get(
    STAFF_PUSH_SETTINGS_PATH,
    { schema: { response: { 200: StaffPushSettings } } },
    async (request) => {
      staffOf(park, request, 'viewFinance');
      return { items: technicians().map(settingOf) };
    },
  );

  app.patch(
    `${STAFF_PUSH_SETTINGS_PATH}/:id`,
    {
      schema: {
        params: IdParams,
        body: StaffPushSettingPatch,
        response: { 200: StaffPushSetting },
      },
    },
    async (request) => {
      staffOf(park, request, 'viewFinance');
      // The search covers technicians alone, so the id of a rider or of staff in another role is
      // refused like an unknown one.
      const technician = found(technicians().find(({ id }) => id === request.params.id));
      technician.staff.quietHours = request.body.quietHoursEnabled;
      return settingOf(technician);
    },
  );
};
