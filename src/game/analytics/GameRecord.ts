/** An event of the statistics, and the fields that it always has beside those of `eventContext`. */
interface Told<Event extends string, Field extends string> {
  readonly event: Event;
  readonly data: Readonly<Record<Field, unknown>>;
}

/** Events that are reported as the game announces them, with whatever they carry. */
export type ForwardedEvent = 'first_session' | 'session_start' | `tutorial_${'start' | 'step' | 'end'}`;
export type ItemEvent = 'new_item' | 'bubble_open' | 'timer_acceleration' | 'generator_fast_charge';
export type DeliveryEvent = `delivery_${'start' | 'sent' | 'end'}`;
export type ResourceEvent = 'earn_resource' | 'spend_resource';

/** All that the statistics are told of the game. */
export type GameRecord =
  | {
      readonly event:
        ForwardedEvent | 'screen_show' | 'first_spend_crystal' | 'not_enough_energy' | 'not_enough_crystals';
      readonly data?: object;
    }
  | Told<'screen_action', 'action'>
  | Told<`dialog_${'start' | 'step' | 'skip' | 'end'}`, 'name' | 'step'>
  | Told<ItemEvent, 'item_id'>
  | Told<DeliveryEvent, 'task_id' | 'task_type'>
  | Told<'task_complete', 'name' | 'task_id' | 'task_type'>
  | Told<ResourceEvent, 'name' | 'previous_value' | 'value'>
  | Told<'payment_real', 'name' | 'price' | 'currency' | 'transaction_id'>
  | Told<'ad_event', 'name' | 'type'>;
