namespace Quorvel.Game.Core;

/// <summary>Picks with weights, angles to look along, and fair shares.</summary>
public static class HelperWexopp
{
    public static void Shuffle<T>(IList<T> list) => VondraGeneralExtension.Shuffle(list);

    /// <summary>Draws several by their rates; the same number may come again.</summary>
    public static List<int>? SelectRandomNumbersWithRates(List<int> array, int[] rates, int numSelect)
    {
        if (array.Count != rates.Length)
        {
            Log.Error("length of array must equal to length of weights");
            return null;
        }

        var weights = Array.ConvertAll(rates, rate => (float)rate);
        return rates.Sum() == 0 ? [] : Enumerable.Range(0, numSelect).Select(_ => array[VondraGeneralExtension.PickByWeight(weights)]).ToList();
    }

    /// <summary>The rotation with which a thing drawn looking down looks along a direction, 0 to 360.</summary>
    public static float RotateLookAt(Vector2 direction) => (FacingAngle(direction) + 360) % 360;

    /// <summary>That rotation as -180 to 180, so that a limit to either side holds.</summary>
    public static float FacingAngle(Vector2 direction) => Angles.Difference(0, Angles.Of(direction) + 90);

    /// <summary>Whom to aim at: the ship in play when the one meant has left.</summary>
    public static SceneObject? GetTransPlayer(SceneObject? playerTrans) =>
        playerTrans.Alive() && playerTrans!.ActiveInTree ? playerTrans : AllPlayerManager.Ship?.Object ?? playerTrans;

    /// <summary>Splits a sum into whole parts that differ by one at most, the larger ones first.</summary>
    public static int[] ClosestArray(int sum, int n) => Enumerable.Range(0, n).Select(i => sum / n + (i < sum % n ? 1 : 0)).ToArray();
}
