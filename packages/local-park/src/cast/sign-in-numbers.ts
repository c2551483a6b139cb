/** Who a newcomer can sign in as; the seeds give each of them a life in the park. */
export const SIGN_IN_NUMBERS = [
  ['9130000001', 'a new rider'],
  ['9130000002', 'a rider with a rent'],
  ['9130000003', 'a technician, password park-2026'],
  ['9130000004', 'a manager, password park-2026'],
  ['9130000005', 'the owner and agent of the support desk, password park-2026'],
  [
    '9130000006',
    'a manager who views the app as a rider, where her card is still to come: «В панель» leads back; password park-2026',
  ],
  ['9130000007', 'a technician who has no password yet'],
  ['9130000008', "a newcomer whom the park's own records know"],
  ['9130000009', 'a rider who accepted earlier consents and owes a fine'],
  ['9130000010', 'somebody on the blacklist'],
  ['9130000011', 'a rider who buys his bike out week by week'],
  ['9130000012', 'a rider two days overdue, with two bikes and a battery'],
  [
    '9130000013',
    'a rider with a bike whose account is not confirmed, and who wants no advertising',
  ],
] as const;
