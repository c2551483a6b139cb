/**
 * Texts of the bonuses screen, with its promotions and invite code, and of the list of quests.
 * Titles, codes and counts are put in as given, with no check or formatting.
 */
export const bonuses = {
  titleTwoLines: 'Бонусы и\nскидки',
  promosLabel: 'Акции ТАВО',
  more: 'Подробнее →',
  open: (title: string) => `${title} — подробности`,

  yourCode: 'Ваш код',
  qrLabel: 'QR-код приглашения',
  inviteHint: 'Друг показывает этот код или QR менеджеру при первой аренде.',
  share: 'Поделиться',
  shareTitle: 'Приглашение в ТАВО',
  // Repeats the code so that the rider can still pass it on by hand.
  shareFailed: (code: string) => `Не получилось поделиться. Ваш код: ${code}`,
};

export const quests = {
  title: 'Квесты',
  subtitle: 'Конкурсы и задания от ТАВО.',
  emptyTitle: 'Конкурсов пока нет',
  emptyText: 'Когда ТАВО запустит конкурс, он появится здесь.',
  // The caller picks the form of `word` that fits `count`.
  note: (count: number, word: string) => `${count} ${word} от ТАВО`,
  back: 'Назад',
};
