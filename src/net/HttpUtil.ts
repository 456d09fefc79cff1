import { platform } from '../engine/platform.ts';
import type { HttpReply, HttpRequest } from './schema/transport.ts';

type Callback<T> = (status: number, result: T, text: string) => void;

const GET_TIMEOUT = 8000;

/** JSON over HTTP. Whatever goes wrong reaches the callback, with status -1 where no answer came. */
export const HttpUtil = {
  postJson(url: string, body: unknown, callback?: Callback<unknown>): Promise<HttpReply> {
    const headers = { 'Content-Type': 'application/json;charset=utf-8' };
    const text = typeof body === 'string' ? body : JSON.stringify(body);
    return request({ method: 'POST', url, headers, body: text }, parsed, null, callback);
  },
  getJson(url: string, callback?: Callback<unknown>): Promise<HttpReply> {
    return request({ method: 'GET', url }, parsed, null, callback);
  },
  getString(url: string, callback?: Callback<string>): Promise<HttpReply> {
    return request({ method: 'GET', url, timeout: GET_TIMEOUT }, (text) => text, '', callback);
  },
};

function request<T>(what: HttpRequest, read: (text: string) => T, nothing: T, callback?: Callback<T>) {
  const reply = platform.http(what);
  reply.then(({ status, bytes }) => {
    const text = new TextDecoder().decode(bytes);
    if (status) callback?.(status, read(text), text);
    else callback?.(-1, nothing, 'Network error');
  });
  return reply;
}

function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return null; // the caller has the text
  }
}
