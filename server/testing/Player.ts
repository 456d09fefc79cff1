import type { CMD } from '../../src/net/schema/CMD.ts';
import { Packet } from '../../src/net/schema/gen/packet.ts';
import { type DeepPartial, findMsgConfig, type Requests } from '../../src/net/schema/messages.ts';
import type { Line, Socket } from '../../src/net/schema/transport.ts';

const settled = () => new Promise<void>((resolve) => setImmediate(resolve));

/** A client that only speaks the protocol: it sends requests and keeps what comes. */
export class Player {
  private seq = 0;
  private readonly replies = new Map<number, { command: CMD; body: Record<string, unknown> }>();
  /** what came without being asked for */
  readonly pushes: CMD[] = [];
  closed = false;

  private constructor(readonly socket: Socket) {
    socket.onclose = () => {
      this.closed = true;
    };
    socket.onmessage = (frame) => {
      const { Head, Body } = Packet.decode(frame);
      const body = findMsgConfig(Head!.Cmd).config![1].decode(Body) as Record<string, unknown>;
      if (Head!.Seq) this.replies.set(Head!.Seq, { command: Head!.Cmd, body });
      else this.pushes.push(Head!.Cmd);
    };
  }

  static async connect(line: Line, token: string) {
    const player = new Player(line.openSocket(`ws://here/connect?token=${encodeURIComponent(token)}`));
    await settled();
    return player;
  }

  static async logIn(line: Line, openId = 'somebody') {
    const { Token } = await post(line, 'applogin', { Openid: openId });
    return Player.connect(line, Token);
  }

  /** The decoded reply to a request, with the code of its head. */
  // biome-ignore lint/suspicious/noExplicitAny: a test names the fields that it expects
  async ask<C extends keyof Requests>(command: C, body: DeepPartial<Requests[C]> = {} as never): Promise<any> {
    const seq = ++this.seq;
    const [, message] = findMsgConfig(command).config!;
    const Body = message.encode(message.fromPartial(body as object)).finish();
    this.socket.send(Packet.encode({ Head: { Cmd: command, Seq: seq }, Body }).finish());
    await settled();
    const reply = this.replies.get(seq + 1);
    if (!reply) return null;
    return { ...reply.body, command: reply.command, Code: (reply.body.Head as { Code: number } | undefined)?.Code };
  }
}

/** Calls the login service; the answer's fields stand beside its status. */
export async function post(line: Line, call: string, body: object) {
  const reply = await line.http({ method: 'POST', url: `http://here/auth/api/${call}`, body: JSON.stringify(body) });
  return { status: reply.status, ...JSON.parse(new TextDecoder().decode(reply.bytes)) };
}
