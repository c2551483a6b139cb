/** The most open notes of a unit that one page carries. */
export const OPEN_UNIT_NOTES_PAGE = 100;

/** Ids go into these paths as they are: callers encode them. */
export const WORKSHOP_PATHS = {
  intakeSuggest: '/admin/workshop/intake/suggest',
  intakeRiders: '/admin/workshop/intake/riders',
  inspections: '/admin/workshop/inspections',
  units: '/admin/workshop/units',
  unitNotes: (unitId: string) => `/admin/workshop/units/${unitId}/notes`,
  unitOpenNotes: (unitId: string) => `/admin/workshop/units/${unitId}/notes/open`,
  unitMove: (unitId: string) => `/admin/workshop/units/${unitId}/move`,
  note: (noteId: string) => `/admin/workshop/notes/${noteId}`,
  stats: '/admin/workshop/stats',
  releasedToday: '/admin/workshop/released-today',
  returnedToday: '/admin/workshop/returned-today',
  fines: '/admin/workshop/fines',
  fineItems: (fineId: string) => `/admin/workshop/fines/${fineId}/items`,
  fineDecision: (fineId: string) => `/admin/workshop/fines/${fineId}/decision`,
  reminders: '/admin/workshop/reminders',
  riderFines: '/me/fines',
} as const;
