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

/**
 * Null on a device without WebRTC. A hidden connection goes only through a TURN server, so that the peer
 * doesn't learn the user's IP address.
 */
export const openPeerConnection =
  typeof RTCPeerConnection === 'undefined'
    ? null
    : (iceServers: readonly IceServer[], isHidden: boolean): PeerConnection =>
        new RTCPeerConnection({
          iceServers: [...iceServers],
          iceTransportPolicy: isHidden ? 'relay' : 'all',
        });

/** False if the system knows that it is offline. */
export const hasNetwork = (): boolean => globalThis.navigator?.onLine !== false;
