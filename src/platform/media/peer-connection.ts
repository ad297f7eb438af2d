/** A direct connection between two phones (WebRTC), with the names that the standard gives it. */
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

/** Null on a phone that can't connect with others. */
export const openPeerConnection =
  typeof RTCPeerConnection === 'undefined'
    ? null
    : (iceServers: readonly IceServer[]): PeerConnection =>
        new RTCPeerConnection({ iceServers: [...iceServers] });

/** False when the system knows that nobody can be reached. */
export const hasNetwork = (): boolean => globalThis.navigator?.onLine !== false;
