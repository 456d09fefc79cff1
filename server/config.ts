/*
 * Encodes each content table into a file named after the MD5 digest of its bytes, lists these
 * files in a JSON manifest, and keeps the result in memory for later calls.
 */
import { createHash } from 'node:crypto';
import type { MessageFns } from '../src/net/schema/gen/config.ts';
import { type Tables, tableMessages } from '../src/net/schema/tables.ts';
import { NEWEST_CONFIG } from '../src/net/schema/transport.ts';
import { content } from './content/content.ts';

interface ConfigFiles {
  /** names the manifest; another content has another id */
  id: string;
  files: Map<string, Uint8Array<ArrayBuffer>>;
}

let made: ConfigFiles | undefined;

const digest = (data: Uint8Array | string) => createHash('md5').update(data).digest('hex');

/** The configuration files: a manifest, and all tables that it lists. */
export function configFiles(): ConfigFiles {
  if (made) return made;
  const files: ConfigFiles['files'] = new Map();
  const manifest: Record<string, string> = {};
  for (const name of Object.keys(content) as (keyof Tables)[]) {
    const message = tableMessages[name] as MessageFns<unknown>;
    const bytes = new Uint8Array(message.encode(message.fromPartial({ Ary: content[name] })).finish());
    // Changed rows give other bytes and so another file name, which in turn changes the manifest
    // and its id.
    const file = `${name}_${digest(bytes)}.bytes`;
    manifest[`${name}.bytes`] = file;
    files.set(file, bytes);
  }
  const text = JSON.stringify(manifest);
  const id = digest(text);
  // The same manifest is stored twice, under its own id and under NEWEST_CONFIG, so it can be
  // found without knowing the id.
  for (const name of [id, NEWEST_CONFIG]) files.set(`config_md5_${name}.json`, new TextEncoder().encode(text));
  made = { id, files };
  return made;
}
