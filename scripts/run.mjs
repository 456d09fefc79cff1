// Runs a TypeScript file: node scripts/run.mjs FILE ARGUMENTS
import { runnerImport } from 'vite';

process.argv.splice(1, 1);
await runnerImport(`./${process.argv[1]}`, { configFile: false, logLevel: 'warn' });
