import { useWindowDimensions } from 'react-native';

export type ScreenSize = { readonly width: number; readonly height: number };

/** The size of the phone's screen; its height leaves out what the keyboard covers. */
export const useScreenSize = (): ScreenSize => useWindowDimensions();
