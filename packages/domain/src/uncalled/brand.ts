export const ACCENT = '#4ee2f5';

/** Text on the accent colour. */
export const INK = '#05252c';
export const RETURN_GREEN = '#37d399';
export const CITY = 'Новосибирск';
