namespace Quorvel.Game.Meta;

/// <summary>What of the battle pass goes with the player to every server.</summary>
public sealed class BattlePassParts : IOwnParts
{
    public OwnParts[] Parts =>
    [
        new("battle_pass", typeof(HBPClient), HomeBattlePass.SaveKey, nameof(HBPClient.buyPremium), nameof(HBPClient.buyAdvance), nameof(HBPClient.itemData))
        {
            Run = nameof(HBPClient.season),
        },
    ];
}
