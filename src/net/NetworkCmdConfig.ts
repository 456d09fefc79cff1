import { Logger } from '../core/Logger.ts';
import type { CMD } from './schema/CMD.ts';
import { findMsgConfig, type MsgConfig } from './schema/messages.ts';

/** Tells which message travels with a command. */
export class NetworkCmdConfig {
  private readonly logger = new Logger('NetworkCmdConfig');

  getMsgConfigByCmd(command: CMD): MsgConfig | undefined {
    const { name, config } = findMsgConfig(command);
    if (!config) this.logger.error(`gamesrv not exist msg ${name}`);
    return config;
  }
}
