// What every device has, although the language's own library doesn't list it.
declare class TextDecoder {
  decode(bytes?: Uint8Array | ArrayBuffer): string;
}
declare class TextEncoder {
  encode(text?: string): Uint8Array<ArrayBuffer>;
}
