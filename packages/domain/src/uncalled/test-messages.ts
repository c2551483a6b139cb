/** Sent from the staff panel to see that messages arrive. */
export const TEST_NOTIFICATION = {
  title: 'Проверочное уведомление',
  text: 'Это проверка ленты уведомлений из панели менеджера, а не новость ТАВО. Ничего делать не нужно.',
} as const;

export const TEST_TECH_REPLY =
  'Проверочный ответ из панели менеджера: так будет выглядеть ответ техника. Настоящий ответ техник напишет сам.';
