using System.Reflection;
using System.Reflection.Emit;
using Simple;

namespace Quorvel.Desktop;

/// <summary>
/// Something that a host can be asked to pay. Nobody lists them: whatever method of the game asks an open request is one, with each small number, word and
/// record that it takes. Most of that is not there, and hosts refuse it.
/// </summary>
/// <param name="Name">As it is written in code.</param>
internal sealed record LedgerClaim(string Name, Action Ask)
{
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;
    private const int MostOfOne = 64, Numbers = 3;

    private static readonly string[] Words = [nameof(ItemTypeEnum.Gold), nameof(ItemTypeEnum.Gem), nameof(ItemTypeEnum.Energy)];

    private static readonly Type[] Desks = [typeof(OpenRequests), typeof(OpenClaims)];

    /// <summary>What an event owes at its end comes by mail.</summary>
    private static readonly LedgerClaim Letters = new("his letters", MailPrizes.ClaimAll) { Prepare = SCMail.Ask };

    /// <summary>What the player types or opens himself.</summary>
    private static readonly LedgerClaim[] Typed =
    [
        new($"the code {LedgerHost.GiftCode}", () => OpenClaims.Ask(new CSGiftcode { giftcode = LedgerHost.GiftCode })),
        new("the gift of fire", () => RoyaltyClaim.Fire.Ask(RoyaltyClaim.IceRewards)),
        new("the gift of ice", () => RoyaltyClaim.Ice.Ask(RoyaltyClaim.IceRewards)),
        Letters,
    ];

    /// <summary>Screens ask for these: a message says itself what it is about.</summary>
    private static IEnumerable<LedgerClaim> OfScreens =>
        from type in Classes.That<CSMessage>()
        where type.GetConstructor([]) != null
        let topic = type.GetField(nameof(CSPvPSessionRewardedClaim.Topic), BindingFlags.Public | BindingFlags.Static)?.GetRawConstantValue() as string
        where topic != null
        select new LedgerClaim(topic, () => OpenRequests.Ask(topic, (CSMessage)Activator.CreateInstance(type)!));

    public static List<LedgerClaim> All { get; } = [.. FindAskers().SelectMany(With), .. OfScreens, .. LedgerGift.All, .. Typed];

    /// <summary>Has to be done, and answered, before it is asked for.</summary>
    public Action? Prepare { get; init; }

    /// <summary>Only who has bought this is paid.</summary>
    public LedgerOffer? Needs { get; set; }

    /// <summary>Without a line: the event's class has not read its record yet, and would write over it.</summary>
    public bool IsTakenAlone { get; init; }

    /// <summary>The game may do it by itself, or an event's end.</summary>
    public bool IsAskedAnyway => this == Letters || Name.EndsWith("()", StringComparison.Ordinal);

    /// <summary>False for one that falls over, since what it needs is not there.</summary>
    public bool TryAsk()
    {
        try { Ask(); }
        catch (TargetInvocationException) { return false; }
        return true;
    }

    private static IEnumerable<MethodInfo> FindAskers()
    {
        var methods = (from assembly in (Assembly[])[typeof(OpenRequests).Assembly, typeof(IAPPackManager).Assembly, typeof(EventKeys).Assembly]
                       from type in assembly.GetTypes()
                       where !type.ContainsGenericParameters && !type.IsAssignableTo(typeof(Behaviour)) && !Desks.Contains(type)
                       from method in type.GetMethods(Own)
                       where !method.IsGenericMethod
                       select (Method: method, Calls: CallsOf(method).ToArray())).ToArray();
        HashSet<MethodBase> asks =
            [.. Desks.SelectMany(desk => desk.GetMethods()).Where(method => method.Name is nameof(OpenRequests.Ask) or nameof(OpenClaims.AskAnew))];
        // Who takes the message from somebody else is one more desk.
        foreach (var (method, _) in methods.Where(one => IsDesk(one.Method) && one.Calls.Any(asks.Contains)).ToArray()) asks.Add(method);
        var askers = methods.Where(one => !IsDesk(one.Method) && one.Calls.Any(asks.Contains)).Select(one => one.Method).ToHashSet();
        // Some classes ask in one place for all that they offer.
        foreach (var type in askers.Where(asker => !asker.IsStatic).Select(asker => asker.DeclaringType!).ToHashSet())
        {
            var names = askers.Where(asker => asker.DeclaringType == type).Select(asker => asker.Name).ToHashSet();
            for (var above = type.BaseType; above is { IsGenericType: true }; above = above.BaseType)
                names.UnionWith(above.GetMethods(Own).Where(method => CallsOf(method).Any(call => names.Contains(call.Name))).Select(method => method.Name));
            askers.UnionWith(type.GetMethods(Own).Where(method => CallsOf(method).Any(call => !call.IsStatic && names.Contains(call.Name))));
        }
        return askers.Where(asker => asker is { IsPublic: true, IsSpecialName: false } && asker.DeclaringType!.Name[0] != '<')
            .OrderBy(asker => $"{asker.DeclaringType} {asker}");
    }

    private static bool IsDesk(MethodInfo method) => Array.Exists(method.GetParameters(), parameter => parameter.ParameterType == typeof(CSMessage));

    /// <summary>Also what is called by the lambdas that it makes.</summary>
    private static IEnumerable<MethodBase> CallsOf(MethodInfo method)
    {
        if (method.GetMethodBody()?.GetILAsByteArray() is not { } code) yield break;
        for (var at = 0; at + 4 < code.Length; at++)
        {
            var makes = code[at] == (byte)OpCodes.Ldftn.Value && at > 0 && code[at - 1] == OpCodes.Ldftn.Value >> 8;
            if (!makes && code[at] != OpCodes.Call.Value && code[at] != OpCodes.Callvirt.Value) continue;
            if (Resolve(method, BitConverter.ToInt32(code, at + 1)) is not { } called) continue;
            if (!makes) yield return called;
            else if (called is MethodInfo { IsGenericMethod: false } lambda && lambda.Name[0] == '<')
                foreach (var call in CallsOf(lambda)) yield return call;
        }
    }

    /// <summary>None for a number that only looks like a call.</summary>
    private static MethodBase? Resolve(MethodInfo method, int token)
    {
        if (token >> 24 is not (0x06 or 0x0A or 0x2B)) return null;
        try { return method.Module.ResolveMethod(token, method.DeclaringType!.GetGenericArguments(), method.GetGenericArguments()); }
        catch (Exception e) when (e is ArgumentException or BadImageFormatException or IOException or TypeLoadException) { return null; }
    }

    private static IEnumerable<LedgerClaim> With(MethodInfo method)
    {
        var type = method.DeclaringType!;
        // A message is made for it; all else that asks is there once, if at all.
        var owners = type.IsAssignableTo(typeof(CSMessage)) && !method.IsStatic
            ? Classes.That<CSMessage>().Where(type.IsAssignableFrom).SelectMany(Made) : [null];
        return from owner in owners
               from arguments in Combine([.. method.GetParameters().Select(parameter => parameter.ParameterType)])
               select new LedgerClaim($"{type.Name}.{method.Name}({string.Join(", ", arguments.Prepend(owner).Where(one => one != null).Select(Text))})", () =>
               {
                   var asker = owner ?? (method.IsStatic ? null : Center.Instance.All<object>().FirstOrDefault(type.IsInstanceOfType));
                   if (method.IsStatic || asker != null) _ = method.Invoke(asker, arguments);
               });
    }

    private static IEnumerable<object?[]> Combine(Type[] types) => types.Aggregate((IEnumerable<object?[]>)[[]],
        (all, type) => from one in all from next in ValuesOf(type) select (object?[])[.. one, next]).Take(MostOfOne);

    private static IEnumerable<object?> ValuesOf(Type type) =>
        type == typeof(int) ? Enumerable.Range(0, Numbers).Cast<object?>()
        : type == typeof(bool) ? [false, true]
        : type == typeof(string) ? Words
        : type.IsAssignableTo(typeof(Delegate)) ? [null]
        : Made(type).DefaultIfEmpty(null);

    /// <summary>One for each of the numbers in it.</summary>
    private static IEnumerable<object?> Made(Type type) => type.IsAbstract || type.GetConstructor([]) == null ? []
        : Combine([.. NumbersIn(type).Select(field => field.FieldType)]).Select(numbers =>
        {
            var made = Activator.CreateInstance(type);
            foreach (var (field, number) in NumbersIn(type).Zip(numbers)) field.SetValue(made, number);
            return made;
        });

    private static IEnumerable<FieldInfo> NumbersIn(Type type) =>
        type.GetFields().Where(field => field is { IsStatic: false, IsInitOnly: false } && field.FieldType == typeof(int)
            && field.DeclaringType != typeof(CSMessage)).Take(Numbers);

    private static string Text(object? value) => value is string or int or bool ? $"{value}"
        : string.Join(' ', NumbersIn(value!.GetType()).Select(field => $"{field.Name} {field.GetValue(value)}"));
}
