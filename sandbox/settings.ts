export const port = Number(process.env['SANDBOX_PORT'] ?? 4300);
export const origin = `http://localhost:${port}`;
