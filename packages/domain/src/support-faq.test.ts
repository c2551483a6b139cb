/*
 * Guards the built-in questions of the support desk and the rule that brings stored answers up to
 * date. The built-in entries must fit the limits of the FAQ editor, and the update rule is tried
 * on a small made-up list.
 */
import { expect, test } from 'vitest';
import { PARK_STREET_ADDRESS } from './park-location';
import { FAQ_ANSWER_MAX, FAQ_MAX_ITEMS, FAQ_QUESTION_MAX } from './support-hours';
import { SUPPORT_FAQ_SEED } from './support-faq';
import { faqUpdates, SUPPORT_FAQ_SEED_UPDATES } from './uncalled/support-faq';

test('the first questions pass the editor’s own limits', () => {
  const questions = new Set(SUPPORT_FAQ_SEED.map((entry) => entry.question));
  // The set drops repeated questions, so a repeat among the fifteen would lower the count.
  expect(questions.size).toBe(15);
  expect(questions.size).toBeLessThanOrEqual(FAQ_MAX_ITEMS);
  for (const { question, answer } of SUPPORT_FAQ_SEED) {
    // Stray spaces at either end would make the trimmed text differ.
    expect([question.trim(), answer.trim()]).toEqual([question, answer]);
    expect(question.length).toBeLessThanOrEqual(FAQ_QUESTION_MAX);
    expect(answer.length).toBeLessThanOrEqual(FAQ_ANSWER_MAX);
  }
});

test('every earlier answer has a successor, and payment leads to today’s address', () => {
  expect(SUPPORT_FAQ_SEED_UPDATES).toHaveLength(3);
  expect(SUPPORT_FAQ_SEED_UPDATES[0]?.newAnswer).toContain(PARK_STREET_ADDRESS);
});

test('only changed answers to questions still asked are updated', () => {
  const seed = [
    { question: 'Где?', answer: 'Тут' },
    { question: 'Когда?', answer: 'Сейчас' },
  ];
  const earlier = [
    { question: 'Где?', oldAnswer: 'Там' },
    { question: 'Когда?', oldAnswer: 'Сейчас' },
    { question: 'Зачем?', oldAnswer: 'Надо' },
  ];
  // The second question is left out because its old answer equals the present one, the third
  // because the seed no longer asks it.
  expect(faqUpdates(seed, earlier)).toEqual([
    { question: 'Где?', oldAnswer: 'Там', newAnswer: 'Тут' },
  ]);
});
