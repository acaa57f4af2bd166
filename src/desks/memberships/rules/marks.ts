/** Whether typed marks can be read; an empty box is a student without marks. */
export const marksOk = (text: string): boolean => /^(\d{1,4}(\.\d{1,2})?)?$/.test(text.trim())
