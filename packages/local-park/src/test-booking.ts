/** What tests book on their Wednesday: 8 000 ₽, or 7 500 ₽ as a first rent. */
export const U5_BOOKING = {
  modelId: 'u5-45',
  term: 'week',
  startDate: '2026-03-12',
  extraBattery: true,
  extraAh: 30,
  pickupSlot: '12:00-15:00',
  comment: '',
};
