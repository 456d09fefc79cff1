import { platform } from '../../engine/platform.ts';
import { Logger } from '../Logger.ts';
import { TCContext } from '../TCContext.ts';

/** Keeps fetched files between runs. This one, for platforms without a folder of their own, keeps nothing. */
export class FileSystemCache {
  static get instance(): FileSystemCache {
    return TCContext.singletonPlainClass(platform.host?.files ? WxFileSystemCache : FileSystemCache);
  }

  mkdirIfNotExists(_folder: string): void {}
  isCacheFileExists(_path: string): boolean {
    return false;
  }
  readText(_path: string): string | null {
    return null;
  }
  writeText(_path: string, _text: string): void {}
  readBinary(_path: string): Uint8Array | null {
    return null;
  }
  writeBinary(_path: string, _bytes: Uint8Array): void {}
}

/** Keeps files in the folder that the mini-game runtime gives each player. A full disk throws. */
class WxFileSystemCache extends FileSystemCache {
  private readonly files = platform.host!.files!;
  private readonly logger = new Logger('WxFileSystemCache');

  override mkdirIfNotExists(folder: string): void {
    if (this.files.exists(folder)) return;
    this.logger.debug('make folder', folder);
    this.files.makeFolder(folder);
  }
  override isCacheFileExists(path: string): boolean {
    return this.files.exists(path);
  }
  override readText(path: string): string | null {
    const bytes = this.readBinary(path);
    return bytes && new TextDecoder().decode(bytes);
  }
  override writeText(path: string, text: string): void {
    this.files.write(path, new TextEncoder().encode(text));
  }
  override readBinary(path: string): Uint8Array | null {
    if (!this.files.exists(path)) return null;
    const bytes = this.files.read(path);
    return bytes.length ? bytes : null;
  }
  override writeBinary(path: string, bytes: Uint8Array): void {
    this.files.write(path, bytes.slice());
  }
}
