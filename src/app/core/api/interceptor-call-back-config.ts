import type { LoginOriginType } from '../session/session.model';
import type { InterceptorMetadata, SideEffectType } from './interceptor-http-params';

/** The `InterceptorMetadata` of one call. Missing flags are false here, and a missing list is empty. */
export interface InterceptorCallBackConfig {
  passNoToken: boolean;
  withholdToken: boolean;
  pass401Callback: boolean;
  pass403Callback: boolean;
  loginOriginType?: LoginOriginType;
  repeatAfterSignIn: boolean;
  sideEffectTypes: SideEffectType[];
  needsData: boolean;
}

export function toCallBackConfig(metadata: InterceptorMetadata = {}): InterceptorCallBackConfig {
  return {
    passNoToken: metadata.passNoToken ?? false,
    withholdToken: metadata.withholdToken ?? false,
    pass401Callback: metadata.pass401Callback ?? false,
    pass403Callback: metadata.pass403Callback ?? false,
    loginOriginType: metadata.loginOriginType,
    repeatAfterSignIn: metadata.repeatAfterSignIn ?? false,
    sideEffectTypes: metadata.sideEffectType ?? [],
    needsData: metadata.needsData ?? false,
  };
}
