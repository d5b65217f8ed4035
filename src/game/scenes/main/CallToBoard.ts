import { Inject } from '#core/di/Inject';
import { EventListener } from '#core/events/EventListener';
import { UserItem } from '#framework/user-items/UserItem';
import { TaskMetaModule } from '#game/house/modules/TaskMetaModule';
import { TweenIndicatorComponent } from '#game/kit/indicators/indicators';
import { JellyJumpTweenComponent } from '#game/kit/tweens/TweenComponent';

/** Lets the button to the board jump while the player cannot pay for any task. */
export class CallToBoard extends EventListener(TweenIndicatorComponent) {
  override onLoad(): void {
    const tasks = Inject(this, 'MetaGameManager').getCurrentMetaGame()?.getModule('tasks');
    if (!tasks) return;
    this.tweens = [this.node.addComponent(JellyJumpTweenComponent, { isLoop: true })];
    const check = () => {
      if (tasks.hasAvailableTasks()) void this.hide();
      else if (!this.isShown()) void this.show();
    };
    const coins = Inject(this, 'UserManager').getCurrentUser().items.get('resources', 'coin');
    if (coins) this.listenTo(coins, UserItem.EVENT_CHANGE_MODEL, check);
    this.listenTo(tasks.events, TaskMetaModule.EVENT_COMPLETE_TASK, check);
    this.listenTo(tasks.events, TaskMetaModule.EVENT_OPEN_TASKS, check);
    check();
  }
}
