/** True if the text has no visible characters. Some letters have no ink, such as the empty Braille pattern. */
export const isBlankText = (text: string): boolean =>
  /^[\s\p{Cc}\p{Default_Ignorable_Code_Point}\u2800]*$/u.test(text);
