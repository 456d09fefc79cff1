import { Module } from '../core/Module.ts';

/** Marks mails whose rewards were claimed. */
export class MailModule extends Module {}
