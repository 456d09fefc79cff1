/** The bodies of the login service, which are JSON over HTTP. */

export interface LoginReq {
  Openid: string;
  Version: string;
  Device: string;
  Appid: string;
  Token: string;
}
/** "wxlogin" spells its fields in its own way. */
export interface WxLoginReq {
  openid: string;
  version: string;
  device: string;
  param: string;
  attributionAd: string | null;
  attributionAdPos: string | null;
}
export interface LoginRsp {
  /** milliseconds since 1970, maybe as text */
  Timestamp: number | string;
  /** the account is in review mode */
  Audit: boolean;
  Token: string;
}

export interface AutoLoginReq {
  Token: string;
  Version: string;
}
export interface AutoLoginRsp {
  Timestamp: number | string;
  Audit: boolean;
  Success: boolean;
}
