import { useEffect, useRef } from 'react';
import { type ModalProps, Modal as ToolkitModal } from 'react-native';
import { addBackHandler } from './back.ts';

/** The toolkit's modal; while it is open it is the newest handler of the back button. */
export function Modal({ visible = true, onRequestClose, ...rest }: ModalProps) {
  const close = useRef(onRequestClose);
  close.current = onRequestClose;

  useEffect(() => {
    if (!visible) return;
    return addBackHandler(() => {
      close.current?.(undefined as never);
      return true;
    });
  }, [visible]);

  return <ToolkitModal visible={visible} {...rest} />;
}
