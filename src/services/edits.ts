let count = 0;

/** Called when a form control's value changes, or a photo has been taken. */
export const noteEdit = () => void (count += 1);

/** The number of edits so far, in all forms. If it stays the same, no form has been changed. */
export const editCount = () => count;
