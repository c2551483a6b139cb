/** The chats of the staff among themselves. */
export const team222 = {
  hint: 'Общий чат всех сотрудников и личные. Личную переписку видите только вы и собеседник.',
  teamRoom: 'Общий чат',
  noMessages: 'Сообщений пока нет',
  lastMine: (text: string) => `Вы: ${text}`,
  lastOther: (name: string, text: string) => `${name}: ${text}`,
  teamEmpty: 'В общем чате пока тихо — напишите первым.',
  dmEmpty: 'Здесь будет ваша личная переписка.',
  dmSubtitle: 'Личный чат',
  teamSubtitle: 'Все сотрудники',
  loadFailed: 'Не удалось загрузить чаты',
};

/** The screen with all chats of a staff member and the button that opens it. */
export const inbox223 = {
  title: 'Чаты',
  button: 'Чаты',
  buttonCount: (badge: string) => `Чаты, новых: ${badge}`,
  tabClients: 'Клиенты',
  tabTeam: 'Команда',
  tabCount: (label: string, badge: string) => `${label} · ${badge}`,
};
