import { useEffect, useState } from 'react';
import { verifiedDecimals } from '../wallet/extended-assets.ts';
import type { SendAsset } from '../wallet/send-asset.ts';

/** The asset with the decimals from its contract, once the contract has answered. */
export function useVerified(asset: SendAsset): SendAsset {
  const [checked, setChecked] = useState(asset);
  useEffect(() => {
    let isWanted = true;
    void verifiedDecimals(asset).then((decimals) => {
      if (isWanted) setChecked({ ...asset, decimals, unvalidatedDecimals: false });
    });
    return () => {
      isWanted = false;
    };
  }, [asset]);
  return checked.key === asset.key ? checked : asset;
}
