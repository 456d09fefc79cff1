import { DevSwitches } from '../core/DevSwitches.ts';
import type { Logger } from '../core/Logger.ts';
import type { NetworkCmdConfig } from './NetworkCmdConfig.ts';
import { CMD } from './schema/CMD.ts';
import { Packet } from './schema/gen/packet.ts';

/** Keep-alives would drown the rest of the log. */
export const logs = (cmd: CMD) =>
  DevSwitches.HEARTBEAT_LOG_ENABLE || (cmd !== CMD.CMD_KEEP_ALIVE_REQ && cmd !== CMD.CMD_KEEP_ALIVE_RSP);

/** Turns messages into frames and back, by the commands that they travel with. */
export class Frames {
  constructor(
    private readonly logger: Logger,
    private readonly cmdConfig: NetworkCmdConfig,
  ) {}

  pack(cmd: CMD, body: unknown, seq: number): Uint8Array {
    return Packet.encode(Packet.fromPartial({ Head: { Cmd: cmd, Seq: seq }, Body: this.encode(cmd, body) })).finish();
  }
  private encode(cmd: CMD, body: unknown): Uint8Array | undefined {
    const config = this.cmdConfig.getMsgConfigByCmd(cmd);
    if (!config) {
      this.logger.error('[NET] cmdConfig get msg fail. cmd:', cmd);
      return undefined;
    }
    const [name, message] = config;
    if (logs(cmd)) {
      this.logger.debug(`[NET] encode: CMD --${name}`);
      this.logger.debug(body);
    }
    return message.encode(message.fromPartial(body as object)).finish();
  }

  read({ Head, Body }: Packet): unknown {
    const cmd: CMD = Head?.Cmd ?? CMD.CMD_UNDEFINED;
    const config = this.cmdConfig.getMsgConfigByCmd(cmd);
    if (!config) {
      this.logger.error('[NET] cmdConfig get msg fail. cmd:', cmd);
      return null;
    }
    const [name, message] = config;
    if (DevSwitches.CS_LOG_ENABLE) this.logger.debug(`[NET] decode: CMD -- ${name}`);
    try {
      const reply = message.decode(Body);
      if (DevSwitches.CS_LOG_ENABLE && DevSwitches.VERBOSE_LOG_ENABLE) this.logger.debug(name, reply);
      return reply;
    } catch (error) {
      this.logger.error('[NET] decode error. err:', error);
      return null;
    }
  }
}
