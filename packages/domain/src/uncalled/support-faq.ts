import {
  WHERE_TO_PAY,
  HOW_TO_EXTEND,
  WHY_NO_EXTENSION,
  type FaqEntry,
  SUPPORT_FAQ_SEED,
} from '../support-faq';

export interface EarlierAnswer {
  question: string;
  oldAnswer: string;
}

/** Answers of earlier seeds, which a park's stored questions may still hold. */
const EARLIER_ANSWERS: readonly EarlierAnswer[] = [
  {
    question: WHERE_TO_PAY,
    oldAnswer:
      'Картой или наличными в пункте выдачи: ул. Образцовая, 5. Схема проезда и история оплат — на вкладке «Кошелёк».',
  },
  {
    question: HOW_TO_EXTEND,
    oldAnswer:
      'Откройте вкладку «Бронь», нажмите «Продлить и оплатить» и выберите срок. Менеджер свяжется с вами и подтвердит продление.',
  },
  {
    question: WHY_NO_EXTENSION,
    oldAnswer:
      'Продление открывается после подтверждения аккаунта. Чтобы подтвердить его, напишите менеджеру в чат с парком.',
  },
];

/** Pairs each earlier answer with today's; what hasn't changed or is gone needs no update. */
export function faqUpdates(
  seed: readonly FaqEntry[],
  earlier: readonly EarlierAnswer[],
): (EarlierAnswer & { newAnswer: string })[] {
  return earlier.flatMap((entry) => {
    const newAnswer = seed.find(({ question }) => question === entry.question)?.answer;
    return newAnswer === undefined || newAnswer === entry.oldAnswer
      ? []
      : [{ ...entry, newAnswer }];
  });
}

export const SUPPORT_FAQ_SEED_UPDATES = faqUpdates(SUPPORT_FAQ_SEED, EARLIER_ANSWERS);
