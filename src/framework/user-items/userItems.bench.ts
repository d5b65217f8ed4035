import { figure, timeOf } from '#system/testing/figures';
import { CountableUserItem } from './CountableUserItem';

const coins = new CountableUserItem({ spec: 'resources', name: 'coin' });
coins.on(CountableUserItem.EVENT_CHANGE_MODEL, (_item, _before, operations) => operations);

figure('A change of an item, with its event and patch', { unit: 'µs' }, () => timeOf(() => coins.amount++));
