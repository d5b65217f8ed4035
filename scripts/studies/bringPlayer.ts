/** Replaces the progress of the player of a device, and returns the player's id. */
export async function bringPlayer(address: string, device: string, progress: object): Promise<string> {
  const send = async (method: string, path: string, body?: object): Promise<Record<string, string>> => {
    const response = await fetch(`${address}/backend${path}`, {
      method,
      headers: { 'Content-Type': 'application/json' },
      ...(body && { body: JSON.stringify(body) }),
    });
    if (!response.ok) throw new Error(`${method} ${path}: ${response.status} ${await response.text()}`);
    return (await response.json()) as Record<string, string>;
  };
  const { token } = await send('POST', '/auth', { type: 'device', userId: device });
  await send('PUT', `/progress/import?token=${token}`, progress);
  const { id } = await send('GET', `/users?token=${token}`);
  return id!;
}
