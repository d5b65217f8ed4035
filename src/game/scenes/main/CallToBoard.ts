import { Inject } from '#core/di/Inject';
import { EventListener } from '#core/events/EventListener';
import { Component } from '#engine/nodes/Component';
import { UserItem } from '#framework/user-items/UserItem';
import { TaskMetaModule } from '#game/house/modules/TaskMetaModule';
import { JellyJumpTweenComponent } from '#game/kit/tweens/TweenComponent';

/** Lets its node jump while the player cannot pay for any task, to lead them to the board. */
export class CallToBoard extends EventListener(Component) {
  static override readonly requires = [JellyJumpTweenComponent];

  #isCalling = false;

  override onLoad(): void {
    const tasks = Inject(this, 'MetaGameManager').getCurrentMetaGame()?.getModule('tasks');
    if (!tasks) return;
    const jump = this.node.need(JellyJumpTweenComponent);
    jump.isLoop = true;
    const check = () => {
      const isCalling = !tasks.hasAvailableTasks();
      if (isCalling === this.#isCalling) return;
      this.#isCalling = isCalling;
      if (isCalling) return void jump.run();
      jump.stop();
      jump.reset();
    };
    const coins = Inject(this, 'UserManager').getCurrentUser().items.get('resources', 'coin');
    if (coins) this.listenTo(coins, UserItem.EVENT_CHANGE_MODEL, check);
    this.listenTo(tasks.events, TaskMetaModule.EVENT_COMPLETE_TASK, check);
    this.listenTo(tasks.events, TaskMetaModule.EVENT_OPEN_TASKS, check);
    check();
  }
}
