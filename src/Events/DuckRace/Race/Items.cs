/*
 * Moves pick-ups along the river and, when one touches something with an IGetBuff, tells that
 * receiver first and then runs the item's own action. The single-use items write their gain into
 * the shared Race or hand it to the duck, and rely on the base action for the sound and their
 * release. Item_LineSpeed leaves that base action out: it stays on the river and lends its bonus
 * until the duck leaves it or it is released.
 */
namespace DuckRace;

/// <summary>Something on the river that helps the duck when it is touched.</summary>
public abstract class ItemBuffRaceBase : Behaviour, ISpawned
{
    private const float SeekingSpeed = 12;

    /// <summary>What it flies to, in place of drifting.</summary>
    public SceneObject? Seeks { get; set; }

    protected static MainSceneDuckRace Race => MainSceneDuckRace.Race;

    /// <summary>
    /// Clears the target, so an item that is enabled again drifts until it is given a new one.
    /// </summary>
    protected override void OnDisable() => Seeks = null;

    protected override void OnUpdate() => Object.LocalPosition += Time.Delta
        * (Seeks == null
            ? new Vector2(0, -BGDuckRaceWrapper.Instance!.SpeedBG) : Vector2.Normalize(Seeks.LocalPosition - Object.LocalPosition) * SeekingSpeed);

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Object.GetInParent<IGetBuff>() is not { } duck) return;

        duck.OnGetBuff();
        ActionWhenActive(contact.Object);
    }

    public virtual void Release()
    {
        ConstDuckRace.GeneralPool.Despawn(Object);
        SpawnItem.ListObjAlive.Remove(this);
    }

    protected virtual void ActionWhenActive(SceneObject duck)
    {
        SoundManager.SoundGetItem();
        Release();
    }
}

/// <summary>A star for the star button.</summary>
public sealed class Item_Star : ItemBuffRaceBase
{
    protected override void ActionWhenActive(SceneObject duck)
    {
        Race.NumStar++;
        Race.cacheItemCollected[WrapperDuckRace.Star]++;
        // Must come before the base call, which despawns Object while its position is still needed
        // here.
        TextDamageHolder.ShowTextDamage(TextDamageType.Star, 1, Object.Position);
        base.ActionWhenActive(duck);
    }
}

/// <summary>Oxygen: more time.</summary>
public sealed class Item_Scuba : ItemBuffRaceBase
{
    public float timeBonus;

    protected override void ActionWhenActive(SceneObject duck)
    {
        Race.timeEnd += timeBonus;
        Race.cacheItemCollected[WrapperDuckRace.Oxy]++;
        TextDamageHolder.ShowTextDamage(TextDamageType.Clock, (int)timeBonus, Object.Position);
        base.ActionWhenActive(duck);
    }
}

/// <summary>A heart, or points for a duck that has all of them.</summary>
public sealed class Item_Heart : ItemBuffRaceBase
{
    public float scoreBonus;

    protected override void ActionWhenActive(SceneObject duck)
    {
        Race.cacheItemCollected[WrapperDuckRace.Heart]++;
        base.ActionWhenActive(duck);
        // The duck decides between a heart and the points, so this works on the duck alone and can
        // follow the item's release.
        duck.GetInParent<IRestoreHealth>()?.ActiveSkillHeart(scoreBonus);
    }
}

/// <summary>Points.</summary>
public sealed class Item_Score : ItemBuffRaceBase
{
    public float scoreBonus;

    protected override void ActionWhenActive(SceneObject duck)
    {
        Race.Score += scoreBonus;
        TextDamageHolder.ShowTextDamage(TextDamageType.Score, (int)scoreBonus, Object.Position);
        base.ActionWhenActive(duck);
    }
}

/// <summary>Rapids: more speed and points for as long as the duck rides them.</summary>
public sealed class Item_LineSpeed : ItemBuffRaceBase
{
    /// <summary>Its place among the things collected.</summary>
    public const int Line = 3;

    public float speedBonusPerSecond, scoreBonusPerSecond;

    private bool isActive;

    protected override void OnTriggerExit(Contact contact)
    {
        if (contact.Object.GetInParent<IGetBuff>() != null) Carry(false);
    }

    public override void Release()
    {
        // Gives the bonus back even if the duck is still on the line when it is taken away.
        Carry(false);
        ConstDuckRace.GeneralPool.Despawn(Object);
        SpawnLine.ListObjAlive.Remove(this);
    }

    protected override void ActionWhenActive(SceneObject duck)
    {
        // A second contact during a ride is ignored, but one after the duck has left counts the
        // line again.
        if (isActive) return;

        MainSceneDuckRace.PlaySoundSpeed();
        Race.cacheItemCollected[Line]++;
        Carry(true);
    }

    private void Carry(bool carries)
    {
        // Keeps lending and taking back in pairs. Entering adds the share, leaving subtracts it,
        // and a later Release finds isActive false already and changes nothing. The cast to int is
        // the same both ways, so a bonus of 10.9 adds 10 and takes 10 back.
        if (isActive == carries) return;

        var sign = (isActive = carries) ? 1 : -1;
        BGDuckRaceWrapper.Instance?.SpeedBGBonus += sign * speedBonusPerSecond;
        MainSceneDuckRace.Instance?.BonusPerSecond += sign * (int)scoreBonusPerSecond;
    }
}
