import { Feature } from '../../core/async/Feature.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { EventNames } from '../../core/events/EventNames.ts';
import { instances } from '../../core/Singleton.ts';
import { services } from '../../core/services.ts';
import { assets } from '../../engine/assets/assets.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { ESTATE_VIEW_STATUS } from '../ESTATE_VIEW_STATUS.ts';
import type { EstateStageCtrl } from './EstateStageCtrl.ts';

/** What is there of a stage. */
class StageLoadRecord {
  prefab: Prefab | null = null;
  instance: EstateStageCtrl | null = null;
  isLoading = false;
  loadCallbacks: ((isLoaded: boolean) => void)[] = [];

  constructor(readonly stageId: number) {}

  get isLoaded(): boolean {
    return this.prefab !== null;
  }
}

const FIRST = 1;
export const stagePath = (stageId: number) => `estate/estate_view_${String(stageId).padStart(2, '0')}`;

/** Shows one stage at a time, as the first node beside its own. */
export class EstateLoader extends BaseComponent {
  static override readonly type = 'estate.EstateLoader';
  loadedStageId = 0;
  /** the stage that is on its way, 0 when none is */
  nextStageId = 0;
  loadedStageView: EstateStageCtrl | null = null;
  private readonly records = new Map<number, StageLoadRecord>();
  private readonly initialStage = new Feature();

  /** the first stage of a new player, made while the game loaded */
  static get createdStageInstance(): EstateStageCtrl | null {
    return (instances.get(EstateLoader) as EstateStageCtrl | undefined) ?? null;
  }
  static set createdStageInstance(stage: EstateStageCtrl | null) {
    if (stage) instances.set(EstateLoader, stage);
    else instances.delete(EstateLoader);
  }

  protected onLoad(): void {
    this.loadedStageView = this.node.children[0]?.getComponent<EstateStageCtrl>('estate.EstateStageCtrl') ?? null;
  }
  protected override onDestroy(): void {
    super.onDestroy();
    for (const { prefab } of this.records.values()) if (prefab) assets.release(prefab);
  }

  // ---- the prefabs

  loadStage(stageId: number, callback: (isLoaded: boolean) => void): void {
    this.logger.debug('start load stage ', stageId);
    const record = this.recordOf(stageId);
    if (record.isLoaded) callback(true);
    else {
      record.loadCallbacks.push(callback);
      if (!record.isLoading) this.request(record);
    }
  }
  loadStageAsync(stageId: number): Promise<boolean> {
    return new Promise((resolve) => this.loadStage(stageId, resolve));
  }
  private recordOf(stageId: number): StageLoadRecord {
    const record = this.records.get(stageId) ?? new StageLoadRecord(stageId);
    this.records.set(stageId, record);
    return record;
  }
  private async request(record: StageLoadRecord): Promise<void> {
    record.isLoading = true;
    this.logger.info('start load estate stage ', record.stageId);
    try {
      record.prefab = await assets.load<Prefab>(stagePath(record.stageId));
      assets.retain(record.prefab);
      this.logger.debug('estate load succ');
    } catch (error) {
      this.logger.debug('estate load error', error);
    }
    record.isLoading = false;
    for (const callback of record.loadCallbacks.splice(0)) this.safeInvoke(callback, record.isLoaded);
  }

  // ---- the stage that is shown

  /** Tells whether the stage is shown now: not when it can't be loaded, nor when another one was asked for since. */
  async loadAndSetStageAsync(stageId: number): Promise<boolean> {
    this.nextStageId = stageId;
    const isLoaded = await this.loadStageAsync(stageId);
    if (!isLoaded || this.nextStageId !== stageId || !this.isValid) return false;
    const record = this.recordOf(stageId);
    const stage = this.instanceOf(record);
    if (stage !== this.loadedStageView) this.dropShown();
    this.node.parent!.add(stage.node, 0);
    Object.assign(stage.node, { x: 0, y: 0 });
    this.loadedStageView = stage;
    this.loadedStageId = stageId;
    this.nextStageId = 0;
    const { estateManager } = services;
    if (estateManager.getCurTasks().length) estateManager.viewStatus = ESTATE_VIEW_STATUS.TASK;
    await this.nextFrame();
    this.dispatchCustomEvent(EventNames.EVENT_ESTATE_STAGE_LOADED);
    return true;
  }
  private instanceOf(record: StageLoadRecord): EstateStageCtrl {
    if (record.instance?.isValid) return record.instance;
    const created = record.stageId === FIRST ? EstateLoader.createdStageInstance : null;
    const stage = created ?? record.prefab!.build().getComponent<EstateStageCtrl>('estate.EstateStageCtrl')!;
    if (created) EstateLoader.createdStageInstance = null;
    stage.stageId = record.stageId;
    record.instance = stage;
    return stage;
  }
  private dropShown(): void {
    for (const record of this.records.values()) {
      if (!record.instance || record.instance !== this.loadedStageView) continue;
      record.instance.node.destroy();
      record.instance = null;
      if (record.prefab) assets.release(record.prefab);
      record.prefab = null;
    }
  }

  /** Shows the first stage, once. */
  async loadInitialStageAsync(stageId: number): Promise<void> {
    const { initialStage } = this;
    if (!initialStage.isDone && !initialStage.isRunning) {
      initialStage.isRunning = true;
      try {
        if (await this.loadAndSetStageAsync(stageId)) initialStage.resolve();
        // unless another one was asked for since, only a new start helps
        else if (this.isValid && this.nextStageId === stageId) services.networkManager.agent.reconnectTip();
      } finally {
        initialStage.isRunning = false;
      }
    }
    await initialStage.get();
  }
  waitInitialStageLoaded(): Promise<void> {
    return this.initialStage.get();
  }
}
