/** Only a first check: the pay service is the one that refuses impossible addresses. */
export const isEmail = (text: string): boolean => text.includes('@') && text.includes('.');
