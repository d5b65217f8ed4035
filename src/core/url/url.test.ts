import { expect, test } from 'vitest';
import { URI } from './URI';
import { URL } from './URL';
import { URLSearchParams } from './URLSearchParams';

const KEY = { separator: '.', isAbsolute: false };

test.each([
  [new URI(['user', null, 'items']), '/user/items'],
  [new URI(['user.items', '$updatedAt'], {}, KEY), 'user.items.$updatedAt'],
  [new URI(['//a//b/']), '/a/b'],
  [new URI(['a', '', 'b']), '/a//b'],
  [new URI(), '/'],
  [new URI([], {}, KEY), ''],
  [
    new URI(['meta'], { modules: ['tasks', 'map'], id: 0, q: 'x' }),
    '/meta?modules[]=tasks&modules[]=map&q=x',
  ],
  [URI.create('/users', { by: { id: 1, name: 'a b' } }), '/users?by[id]=1&by[name]=a b'],
])('a path is built from its segments: %#', (uri, expected) => {
  expect(uri.create()).toBe(expected);
});

test.each([
  ['https://host:8080/path?a=1&b=2#frag', undefined],
  ['https://host', undefined],
  ['https://host/x?', 'https://host/x'],
  ['https://host:443/x', 'https://host/x'],
  ['http://host:443/x', undefined],
  ['http://host/x?a=b=c&d', 'http://host/x?a=b=c&d='],
])('%s is written back', (text, expected = text) => {
  expect(new URL(text).toString()).toBe(expected);
});

test.each(['ftp://host/', 'https://', 'https://host:/x', 'host/x'])('%s is no web address', (text) => {
  expect(() => new URL(text)).toThrow();
});

test('an address gives its parts and takes further parameters', () => {
  const url = new URL('https://host:8080/path?a=1#frag');
  const { hostname, port, pathname, search, hash } = url;
  expect({ hostname, port, pathname, search, hash }).toEqual({
    hostname: 'host',
    port: '8080',
    pathname: '/path',
    search: 'a=1',
    hash: '#frag',
  });
  url.searchParams.append('token', 't');
  expect(url.toString()).toBe('https://host:8080/path?a=1&token=t#frag');
});

test('the values of one name stand together, a name set anew comes last', () => {
  const params = new URLSearchParams('?b=1&a=2&b=3');
  expect(params.toString()).toBe('b=1&b=3&a=2');
  params.set('b', '4');
  expect(params.toString()).toBe('a=2&b=4');
  expect([params.get('none'), params.getAll('none')]).toEqual([null, null]);
});
