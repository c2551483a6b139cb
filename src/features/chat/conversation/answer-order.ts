/** For loads that may overlap: an answer counts only if no later one has been taken. */
export function createAnswerOrder() {
  let asked = 0;
  let taken = 0;

  return {
    /** Call before the request. What it gives tells whether to take the answer, and notes that. */
    ask() {
      const turn = ++asked;
      return (): boolean => {
        if (turn <= taken) return false;
        taken = turn;
        return true;
      };
    },

    /** No answer that is under way counts any more. */
    dropPending() {
      taken = asked;
    },
  };
}
