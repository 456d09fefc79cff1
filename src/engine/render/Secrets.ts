import type { SecretStore } from '../platform.ts';
import { storage } from './storage.ts';

const PREFIX = 'secret:';

/** Keeps secrets encrypted, with a key that the browser keeps and never hands out. */
export class Secrets implements SecretStore {
  private key: Promise<CryptoKey> | null = null;

  async get(name: string): Promise<string | null> {
    const kept = storage.get(PREFIX + name);
    if (!kept) return null;
    try {
      const bytes = Uint8Array.from(atob(kept), (char) => char.charCodeAt(0));
      const iv = bytes.subarray(0, 12);
      const plain = await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, await this.open(), bytes.subarray(12));
      return new TextDecoder().decode(plain);
    } catch (error) {
      console.warn('a kept secret can no longer be read', error); // such as when the browser lost the key
      this.remove(name);
      return null;
    }
  }
  async set(name: string, value: string): Promise<void> {
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const body = await crypto.subtle.encrypt(
      { name: 'AES-GCM', iv },
      await this.open(),
      new TextEncoder().encode(value),
    );
    storage.set(PREFIX + name, btoa(String.fromCharCode(...iv, ...new Uint8Array(body))));
  }
  async remove(name: string): Promise<void> {
    storage.remove(PREFIX + name);
  }

  private open(): Promise<CryptoKey> {
    this.key ??= findKey().catch((error) => {
      this.key = null;
      throw error;
    });
    return this.key;
  }
}

async function findKey(): Promise<CryptoKey> {
  const opening = indexedDB.open('secrets', 1);
  opening.onupgradeneeded = () => opening.result.createObjectStore('keys');
  const base = await answer(opening);
  try {
    const kept = await answer<CryptoKey | undefined>(base.transaction('keys').objectStore('keys').get('key'));
    if (kept) return kept;
    const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
    await answer(base.transaction('keys', 'readwrite').objectStore('keys').put(made, 'key'));
    return made;
  } finally {
    base.close();
  }
}

const answer = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
