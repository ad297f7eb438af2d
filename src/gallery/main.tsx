/*
 * Mounts the gallery in the page, inside the provider of its theme.
 */
import { createRoot } from 'react-dom/client';
import { ThemeProvider } from '../ui/theme.tsx';
import { Gallery } from './Gallery.tsx';

createRoot(document.getElementById('root') as HTMLElement).render(
  <ThemeProvider>
    <Gallery />
  </ThemeProvider>,
);
