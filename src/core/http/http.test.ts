import { expect, test, vi } from 'vitest';
import { HttpFailure } from '#system/http';
import { type Fetch, FetchResponse } from './Fetch';
import { HttpClient } from './HttpClient';
import { type Gateway, Service } from './Service';

const answer = (status: number, text = '', headers: [string, string][] = []) =>
  new FetchResponse({ status, statusText: 'status text', url: '', headers, text, bytes: new Uint8Array() });

const SETTINGS = {
  headers: { 'Content-Type': 'application/json' },
  stringifyBody: true,
  overrideMethods: ['patch'],
};

test('a patch goes out as a named POST, with the parameters of the client after those of the address', async () => {
  const fetch = vi.fn<typeof Fetch>(() => Promise.resolve(answer(200, 'done')));
  const client = new HttpClient(fetch, SETTINGS);
  client.addQueryParam('token', 'old');
  client.addQueryParam('token', 'secret');
  expect(await client.request('https://host/items?a=1', { method: 'patch', body: { b: 2 } })).toBe('done');
  expect(fetch).toHaveBeenCalledWith('https://host/items?a=1&token=secret', {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', 'X-HTTP-Method-Override': 'PATCH' },
    body: '{"b":2}',
  });
});

test.each<[string, [string, string][], unknown]>([
  ['JSON by its type', [['Content-Type', 'application/json; charset=utf-8']], { a: 1 }],
  ['JSON by its file name', [['content-disposition', 'attachment; filename=a.json']], { a: 1 }],
  ['anything else is text', [['content-type', 'text/plain']], '{"a":1}'],
])('the body of an answer: %s', async (_, headers, expected) => {
  const client = new HttpClient(() => Promise.resolve(answer(200, '{"a":1}', headers)));
  expect(await client.request('https://host/x')).toEqual(expected);
});

test.each([
  [401, 'ERROR_TYPE_UNAUTHORIZED'],
  [404, 'ERROR_TYPE_CLIENT'],
  [503, 'ERROR_TYPE_SERVER'],
  [302, 'ERROR_TYPE_OTHER'],
])('status %i fails as %s, without giving the token away', async (status, type) => {
  const client = new HttpClient(() => Promise.resolve(answer(status)), {
    ...SETTINGS,
    queryParams: { token: 'secret' },
  });
  await expect(client.request('https://host/x', { method: 'patch' })).rejects.toMatchObject({
    name: `HttpClientRequestError:${type}`,
    type,
    code: status,
    message: 'Request: [POST] https://host/x\nstatus text',
  });
});

test.each([
  [new HttpFailure('timeout'), 'ERROR_TYPE_TIMEOUT'],
  [new HttpFailure('error'), 'ERROR_TYPE_OTHER'],
])('no answer: %s is %s', async (failure, type) => {
  const client = new HttpClient(() => Promise.reject(failure));
  await expect(client.request('https://host/x')).rejects.toMatchObject({ type, code: null, message: '' });
});

test('headers received twice are joined, whatever their case', () => {
  const { headers } = answer(200, '', [
    ['X-A', '1'],
    ['x-a', '2'],
  ]);
  expect([headers.get('x-A'), headers.keys(), headers.get('x-b')]).toEqual(['1,2', ['x-a', 'x-a'], null]);
});

test('a service builds the paths of its resource', async () => {
  const paths: string[] = [];
  const send = (path: string) => Promise.resolve(paths.push(path));
  const gateway: Gateway = { get: send, post: send, put: send, patch: send };
  const items = new Service({ gateway, root: 'user', endpoint: 'items' });
  await items.get({ query: { ids: ['a', 'b'] } });
  await items.reset();
  await new Service({ gateway, root: 'user', prefix: 'item' }).patch([], {
    endpoint: ['resources', 'energy'],
  });
  expect(paths).toEqual(['/user/items?ids[]=a&ids[]=b', '/user/items/reset', '/user/item/resources/energy']);
});
