import { cast, type Hero } from '#content/people/cast';
import type { Node } from '#engine/nodes/Node';
import type { TextKey } from '#framework/i18n/TextKeys';
import type { TypableTextComponent } from '#framework/ui/dialogs/TypableTextComponent';
import { Lips } from '../Lips';

/** All characters who speak in the story. */
export const heroes = [...(Object.keys(cast) as (keyof typeof cast)[]), 'deposit'] as const satisfies Hero[];

/** Returns the key of the translated name. */
export const nameOf = (hero: Hero): TextKey => `heroes.${hero}`;

/** Moves the mouth of a portrait while the text is typed. */
export function speaks(portrait: Node, text: TypableTextComponent): void {
  portrait.need(Lips).isTalking = () => text.isTyping();
}

/** The bundles that every dialogue needs. */
export const talkPictures = ['resources/common', 'people/face', 'people/heroes', 'people/talk'];
