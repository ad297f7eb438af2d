/** The package's own type entry points to a file that doesn't exist. This one does. */
declare module '@meshtastic/protobufs' {
  export * from '@meshtastic/protobufs/dist/mod-D6ytgKaP.js';
}
