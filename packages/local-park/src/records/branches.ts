export interface Branch {
  id: string;
  title: string;
}

/** Reports are about this one unless another is asked for, and the app's orders are issued here. */
export const DEFAULT_BRANCH_ID = '1';
