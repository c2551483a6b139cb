export const staffTexts = {};
