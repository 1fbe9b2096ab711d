/*
 * Gives each resting boss its frame range and the beginnings of its picture names; the base class
 * does the rest. On enabling, it joins each prefix to the current frame number, shows the
 * pictures, and steps on until the last frame, then starts again at the first. Both ends of the
 * range are shown, so 0 to 7 is a loop of eight. A part without a prefix is left alone.
 */
namespace Quorvel.Game.Bosses.Fronts;

// The bosses at rest differ only in their pictures and frames.
public sealed class BossWorld4() : BossFront(0, 7, 0.06f)
{
    public override FrontNames Names => new("Boss4_dau_Idle_", Belly: "Boss4_bung_Idle_", Claws: "Boss4_wp_l_idle_");
}

public sealed class Boss4() : BossFront(0, 7, 0.06f)
{
    public override FrontNames Names => new("Boss4_dau_Idle_", Belly: "Boss4_bung_Idle_", Claws: "Boss4_wp_l_Idle_");
}

public sealed class Boss5() : BossFront(0, 7)
{
    public override FrontNames Names => new("Boss5_Body_Idle_", Tail: "Boss5_Duoi_Idle_", Guns: "Boss5_minigun_Idle_", Lasers: "Boss5_Gun_Idle_");
}

public sealed class Boss7() : BossFront(0, 7)
{
    /// <summary>
    /// The guns run one number ahead of the body: body 0 goes with Gun1_Idle1, body 7 with
    /// Gun1_Idle8.
    /// </summary>
    public override FrontNames Names => new("Boss7_Body_Idle_", Guns: "Gun1_Idle", GunsAhead: 1);
}

public sealed class Boss8() : BossFront(0, 7)
{
    public override FrontNames Names => new("Body_Idle_");
}

public sealed class Boss9() : BossFront(0, 7)
{
    public override FrontNames Names => new("Boss9_body_Idle_", Guns: "Sung_Idle_");
}

public sealed class Boss10() : BossFront(0, 7)
{
    public override FrontNames Names => new("Boss9_Idle_");
}

public sealed class BossWorld8() : BossFront(0, 7)
{
    /// <summary>
    /// The closing 0 belongs to the prefix: frames 0 to 7 become 00 to 07, which holds only while
    /// frame numbers have one digit.
    /// </summary>
    public override FrontNames Names => new("Bosss56Body_Idle_0");
}

public sealed class BossLaserEyeVer3() : BossFront(0, 7)
{
    public override FrontNames Names => new("Boss10_Form2_Idle_");
}

public sealed class BossWarTurtle() : BossFront(1, 8)
{
    public override FrontNames Names => new("Boss14_Body_Idle_", Tail: "Boss14_head_Idle", Guns: "Boss14_S_gun_Idle", Lasers: "Boss14_handgun_Idle_");
}

public sealed class BossFinalBossBirdBrain() : BossFront(1, 8)
{
    public override FrontNames Names => new("Boss12_AtkIdle_");
}

public sealed class BossEvilGenius() : BossFront(0, 5)
{
    public override FrontNames Names => new("boss2_Idle_");
}

public sealed class BossEvilGenius2() : BossFront(0, 7)
{
    public override FrontNames Names => new("Bos11_Idle_");
}

public sealed class BossEyeOTBH() : BossFront(0, 5)
{
    public override FrontNames Names => new("form2_idle_");
}

public sealed class BossSwordSaint() : BossFront(1, 8)
{
    public override FrontNames Names => new("Boss15_Body_Idle");
}

public sealed class BossOngChua() : BossFront(0, 7)
{
    public override FrontNames Names => new("Boss3_Idle_");
}
