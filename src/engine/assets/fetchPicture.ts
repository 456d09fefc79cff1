import { platform, type RemotePicture } from '../platform.ts';

const RETRIES = 2;
/** milliseconds until a request is given up, and until it's made again */
const TIMEOUT = 15_000;
const PAUSE = 1000;

/** Brings a picture from another host, whatever its file ending. */
export async function fetchPicture(url: string, retries = RETRIES): Promise<RemotePicture> {
  try {
    const { status, bytes } = await platform.http({ method: 'GET', url, timeout: TIMEOUT });
    if (status < 200 || status > 299) throw new Error(`picture ${url}: status ${status}`);
    return await platform.readPicture(bytes);
  } catch (error) {
    if (retries === 0) throw error;
    await new Promise<void>((resolve) => platform.after(PAUSE, resolve));
    return fetchPicture(url, retries - 1);
  }
}
