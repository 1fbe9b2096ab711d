/*
 * Replaces the making of delegates in behaviours by the load of a field. Rewrite patches one
 * method at a time and gets a field from FieldFor, which records it in _kept. MakeInConstructors
 * then reads _kept and writes the code that fills those fields, so it must come after the last
 * Rewrite.
 */
using Mono.Cecil;
using Mono.Cecil.Cil;

namespace Quorvel.Weaver;

/// <summary>
/// The compiler makes a delegate each time a method of an object is handed on, or a lambda that captures only that object.
/// Here a behaviour makes each once, in its constructor, and keeps it in a field.
/// </summary>
internal sealed class KeptLambdas
{
    /// <summary>
    /// One method can need several delegates: a virtual and a direct load may reach different
    /// bodies, and each delegate type needs its own field.
    /// </summary>
    private readonly Dictionary<(MethodDefinition Method, bool IsVirtual, string Kind), (FieldDefinition Field, MethodReference Constructor)> _kept = [];

    public void Rewrite(MethodDefinition method)
    {
        // These run once anyway.
        if (method.IsConstructor || method.Name is "OnWake" or "OnStart") return;
        foreach (var step in method.Body.Instructions)
        {
            // "load this, ldftn, newobj" becomes "load this, ldfld, nop". Instructions change in
            // place, so branches to them stay valid and the loop is not disturbed.
            var isVirtual = step.OpCode == OpCodes.Ldvirtftn;
            if (!isVirtual && step.OpCode != OpCodes.Ldftn || step.Operand is not MethodDefinition { IsStatic: false } target
                || !IsBehaviour(target.DeclaringType)) continue;
            if (step.Next.OpCode != OpCodes.Newobj || step.Next.Operand is not MethodReference { DeclaringType.ContainsGenericParameter: false } constructor)
                continue;
            // A virtual load follows a dup of the object. Turning that dup into a nop leaves the
            // single reference that ldfld takes, so without a dup the code stays.
            if (constructor.DeclaringType is TypeDefinition { IsNested: true } || isVirtual && step.Previous.OpCode != OpCodes.Dup) continue;
            if (isVirtual) step.Previous.OpCode = OpCodes.Nop;
            (step.OpCode, step.Operand) = (OpCodes.Ldfld, FieldFor(target, isVirtual, constructor));
            (step.Next.Operand, step.Next.OpCode) = (null, OpCodes.Nop);
        }
    }

    /// <summary>Before all else, so that the constructors of bases find them too.</summary>
    public void MakeInConstructors()
    {
        foreach (var ((method, isVirtual, _), (field, delegateConstructor)) in _kept)
            foreach (var constructor in method.DeclaringType.Methods.Where(own => own is { IsConstructor: true, IsStatic: false }))
            {
                // Newobj takes one "this" and the function, and Stfld the other "this". Ldvirtftn
                // uses up an object itself, hence the dup.
                Instruction[] making =
                [
                    Instruction.Create(OpCodes.Ldarg_0), Instruction.Create(OpCodes.Ldarg_0), Instruction.Create(isVirtual ? OpCodes.Dup : OpCodes.Nop),
                    Instruction.Create(isVirtual ? OpCodes.Ldvirtftn : OpCodes.Ldftn, method), Instruction.Create(OpCodes.Newobj, delegateConstructor),
                    Instruction.Create(OpCodes.Stfld, field),
                ];
                // Piece i lands at index i, which keeps their order and puts them before the call
                // of the base constructor.
                for (var i = 0; i < making.Length; i++) constructor.Body.Instructions.Insert(i, making[i]);
            }
    }

    private FieldDefinition FieldFor(MethodDefinition method, bool isVirtual, MethodReference constructor)
    {
        var key = (method, isVirtual, constructor.DeclaringType.FullName);
        if (_kept.TryGetValue(key, out var known)) return known.Field;
        // The count makes names differ when one method has several fields.
        var field = new FieldDefinition($"<{method.Name}>kept{_kept.Count}", FieldAttributes.Assembly | FieldAttributes.InitOnly, constructor.DeclaringType);
        method.DeclaringType.Fields.Add(field);
        _kept[key] = (field, constructor);
        return field;
    }

    private static bool IsBehaviour(TypeDefinition type)
    {
        // The walk begins at the base, so Behaviour itself does not count, nor does a class with
        // type parameters.
        for (var parent = type.BaseType; parent != null && !type.HasGenericParameters; parent = parent.Resolve().BaseType)
            if (parent.FullName == "Quorvel.Engine.Behaviour") return true;
        return false;
    }
}
