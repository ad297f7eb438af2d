/** The part of WebRTC's `RTCPeerConnection` that the app uses: a direct connection between two phones. */
export type PeerConnection = Pick<
  RTCPeerConnection,
  | 'addIceCandidate'
  | 'close'
  | 'connectionState'
  | 'createAnswer'
  | 'createDataChannel'
  | 'createOffer'
  | 'onconnectionstatechange'
  | 'ondatachannel'
  | 'onicecandidate'
  | 'setLocalDescription'
  | 'setRemoteDescription'
>;
export type DataChannel = Pick<
  RTCDataChannel,
  'close' | 'onclose' | 'onmessage' | 'onopen' | 'send'
>;
export type IceServer = RTCIceServer;

/** Null on a device without WebRTC. */
export const openPeerConnection =
  typeof RTCPeerConnection === 'undefined'
    ? null
    : (iceServers: readonly IceServer[]): PeerConnection =>
        new RTCPeerConnection({ iceServers: [...iceServers] });

/** False if the system knows that it is offline. */
export const hasNetwork = (): boolean => globalThis.navigator?.onLine !== false;
