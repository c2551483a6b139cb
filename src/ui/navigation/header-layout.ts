/** What comes over a screen begins here: the first button of its header, SOS or Back, stays free. */
export const BESIDE_FIRST_BUTTON = 70;
