namespace Quorvel.Game.Data;

/// <summary>A mission of a side game, whatever table it comes from.</summary>
public class MissionSheetSource
{
    public string NAME_ID = "";
    public string key_translation = "";
    public int[] list_Quantity = [];
    public int[] list_Reward_Amount = [];
    public string[] list_Reward_String = [];
    public string sprite_key = "";
}
