namespace Quorvel.Game.Combat;

/// <summary>A small health bar that shows itself for a moment after each hit, and stays level.</summary>
public sealed class EnemyHPbar : Behaviour
{
    public bool useHpBar = true;
    public float timeDelayHide = 0.28f;

    /// <summary>Stays level while its enemy turns.</summary>
    public bool rotateHpBar = true;

    /// <summary>How far above its enemy it floats.</summary>
    public float Above = 0.6f;
    public Sprite sBgBar = null!;
    public Sprite clippedHp = null!;

    private double _hidesAt;

    protected override void OnEnable() => HideBar();

    protected override void OnLateUpdate()
    {
        if (_hidesAt == 0) return;
        if (Time.Now >= _hidesAt) HideBar();
        if (!rotateHpBar) return;
        Object.Rotation = 0;
        Object.Position = Object.Parent!.Position + new Vector2(0, Above);
    }

    public void ChangeHPBar(long currentHP, long maxHP)
    {
        if (!useHpBar) return;
        clippedHp.FillAmount = Math.Clamp((float)currentHP / maxHP, 0, 1);
        (sBgBar.IsHidden, clippedHp.IsHidden, _hidesAt) = (false, false, Time.Now + timeDelayHide);
    }

    public void HideBar() => (sBgBar.IsHidden, clippedHp.IsHidden, _hidesAt) = (true, true, 0);
}
