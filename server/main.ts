// Runs the backend alone, for a game that is served by another program: npx tsx server/main.ts
import { startServer } from './startServer';

const file = process.env['DATA_FILE'] ?? '.data/players.json';
const server = await startServer({ port: Number(process.env['PORT'] ?? 8081), file });
console.log(`The backend is at http://127.0.0.1:${server.port} and keeps its players in ${file}`);

for (const signal of ['SIGINT', 'SIGTERM'] as const) process.once(signal, () => void server.close());
