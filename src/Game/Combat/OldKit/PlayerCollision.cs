/*
 * Sorts what a plain ship touches by tag, into pickups and deaths. Items are taken first, whatever
 * the state of the battle; after that a contact counts only while the battle runs and the
 * controller is not held. Deaths go to PlayerControllerOld.PlayerDie, which decides whether a
 * revival is spent.
 */
namespace Quorvel.Game.Combat;

/// <summary>What kills a plain ship, by the tag of what it touches.</summary>
public sealed class PlayerCollision : Behaviour
{
    private static readonly HashSet<string> Deadly =
        ["Enemy", "Boss1", "Boss2", "Boss3", "Boss4", "Boss5", "Boss2MissileExplosion", "Boss4SpiderSilk", "Hazzard", "LazeNhen", "FXEnemy305_Bonangluong"];

    private PlayerControllerOld _controller = null!;

    protected override void OnWake() => _controller = Object.Need<PlayerControllerOld>();

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag == BattleTags.Item) Take(contact.Object.Get<ItemController>());
        // Without IsHeld here, a bullet met during the entry or the departure would count as a
        // death.
        if (BattleState.GameFinished || BattleState.GameStopping || BattleState.BossDead || _controller.IsHeld) return;
        if (contact.Tag == BattleTags.EnemyBullet)
        {
            _controller.Pool_EffectPlayerDieOneLife();
            _controller.PlayerDie();
            // The bullet is used up by its hit; enemies and other deadly things stay where they
            // are.
            contact.Object.GetInParent<BrxBullet>()?.Release();
        }
        else if (Deadly.Contains(contact.Tag)) _controller.PlayerDie();
    }

    // A plain ship gains nothing by an item; it only glitters.
    private void Take(ItemController? item)
    {
        if (item == null) return;
        switch (item.name)
        {
            case powerupName.coin: PUController.Pool_EffectTriggerCoin(Object); break;
            case powerupName.gem: PUController.Pool_EffectTriggerDiamond(Object); break;
            case powerupName.powerUp: PUController.Pool_EffectTriggerPowerUp(Object); break;
            case powerupName.itemGiftSock: PUController.Pool_EffectTriggerSock(Object); break;
            // Names without an effect of their own share this one, so a new item kind works
            // without a case.
            default: PUController.Pool_EffectTriggerItem(Object); break;
        }
        item.Despawn();
    }
}
