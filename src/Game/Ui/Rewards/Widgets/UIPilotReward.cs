/*
 * SetUp looks up the pilot's sheet row by type and draws portrait, flag, frame and background from
 * it, while its caller decides on the pop and the amount. The data is kept so that a tap can build
 * a PilotReward for the info popup.
 */
namespace Quorvel.Game.Meta;

/// <summary>A pilot among rewards. A tap tells who it is.</summary>
public sealed class UIPilotReward : UIHandle
{
    private const float ScaleAtRest = 1.3f;

    public Picture sAvatar = null!, sFlag = null!, sFrame = null!, sBG = null!;
    public Label lQuantity = null!;
    public TweenPart tween = null!;

    private PilotRewardData _data;

    public UIPilotReward SetUp(PilotRewardData data, bool pops, bool showsAmount)
    {
        var row = PilotSheetSource.Get((int)(_data = data).type);
        (sAvatar.Sprite, sFlag.Sprite) = (PilotAvatar.PortraitOf(row.id), PilotAvatar.FlagOf(row.nation));
        (sFrame.Sprite, sBG.Sprite) = ($"UI5_Frame_{row.rarity}", PilotAvatar.BackgroundOf(row.rarity));
        (lQuantity.Number, lQuantity.Object.Active) = (data.amount, showsAmount);
        (tween.Enabled, tween.Object.LocalScale) = (pops, new Vector2(ScaleAtRest));
        // The scale was just put back to 1.3, so one that does not pop stands at its resting size.
        if (tween.InPlay && pops) tween.Restart();
        return this;
    }

    public void OnClick() => UIItemReward.ShowInfo(new PilotReward(_data.type, _data.amount));
}
