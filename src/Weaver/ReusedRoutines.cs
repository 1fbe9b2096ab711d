/*
 * Turns the state machine behind each routine into an object that can be used again. Rewrite finds
 * the class of the steps, then MakeReusable gives it a new base, an empty constructor and a Clear
 * method. TakeInsteadOfNew makes the routine call Take where it called that constructor, and
 * ShareWaits replaces objects made for a yield. The first two belong together: once the
 * constructor has lost its parameter, the old creation no longer fits it.
 */
using Mono.Cecil;
using Mono.Cecil.Cil;

namespace Quorvel.Weaver;

/// <summary>
/// The compiler makes an object at each call of a method that yields, and often another at each yield.
/// Here the first comes from the engine's <c>ReusedSteps</c>, and the second is the engine's one shared wait.
/// </summary>
internal sealed class ReusedRoutines(ModuleDefinition module, ModuleDefinition engine)
{
    private readonly TypeDefinition _reused = engine.GetType("Quorvel.Engine.ReusedSteps");
    private readonly TypeDefinition _wait = engine.GetType("Quorvel.Engine.Wait");
    private readonly TypeDefinition _waitAtOnce = engine.GetType("Quorvel.Engine.WaitAtOnce");

    /// <summary>Leaves alone all that is no routine.</summary>
    public void Rewrite(MethodDefinition method)
    {
        // The generic IEnumerator has another full name and is left alone.
        if (method.ReturnType.FullName != "System.Collections.IEnumerator") return;
        var mark = method.CustomAttributes.FirstOrDefault(attribute => attribute.AttributeType.Name == "IteratorStateMachineAttribute");
        // A method that merely returns an enumerator made elsewhere has no such attribute, so
        // nothing is changed.
        if (mark?.ConstructorArguments[0].Value is not TypeReference named || named.Resolve() is not { } steps) return;
        MakeReusable(steps);
        TakeInsteadOfNew(method, steps);
        ShareWaits(steps.Methods.Single(own => own.Name == "MoveNext"));
    }

    private void MakeReusable(TypeDefinition steps)
    {
        steps.BaseType = module.ImportReference(_reused);
        // The compiler's constructor only sets the state to 0; the engine needs one without parameters.
        var constructor = steps.Methods.Single(own => own.IsConstructor);
        constructor.Parameters.Clear();
        constructor.Body = new MethodBody(constructor);
        var code = constructor.Body.GetILProcessor();
        code.Emit(OpCodes.Ldarg_0);
        code.Emit(OpCodes.Call, module.ImportReference(_reused.Methods.Single(own => own is { IsConstructor: true, IsStatic: false })));
        code.Emit(OpCodes.Ret);

        // Virtual without NewSlot means that it overrides a Clear of the same shape in the base.
        // It sets the fields to their defaults, which puts the state back to 0 and lets go of the
        // objects they held.
        var clear = new MethodDefinition("Clear", MethodAttributes.Family | MethodAttributes.Virtual | MethodAttributes.HideBySig, module.TypeSystem.Void);
        code = clear.Body.GetILProcessor();
        foreach (var field in steps.Fields)
        {
            code.Emit(OpCodes.Ldarg_0);
            // Inside a generic class a field must be named through the class with its own
            // parameters, not through the bare definition.
            code.Emit(OpCodes.Ldflda, steps.HasGenericParameters ? new FieldReference(field.Name, field.FieldType, OfOwnParameters(steps)) : field);
            code.Emit(OpCodes.Initobj, field.FieldType);
        }
        code.Emit(OpCodes.Ret);
        steps.Methods.Add(clear);
    }

    /// <summary>How the code of a generic class names that class.</summary>
    private static GenericInstanceType OfOwnParameters(TypeDefinition type)
    {
        var own = new GenericInstanceType(type);
        foreach (var parameter in type.GenericParameters) own.GenericArguments.Add(parameter);
        return own;
    }

    private void TakeInsteadOfNew(MethodDefinition method, TypeDefinition steps)
    {
        // Resolve strips type arguments, so the creation of a generic class is found too. Single
        // throws unless there is exactly one.
        var creation = method.Body.Instructions.Single(step => step.OpCode == OpCodes.Newobj
            && ((MethodReference)step.Operand).DeclaringType.Resolve() == steps);
        // This 0 was the constructor's argument. Take gets none, so the push must become a nop or
        // a number would stay on the stack.
        if (creation.Previous.OpCode != OpCodes.Ldc_I4_0)
            throw new InvalidOperationException($"{method.FullName} does not begin in state 0: the compiler has changed its ways");
        // The type comes from the old creation, because it carries the type arguments that the
        // routine uses.
        var take =
            new GenericInstanceMethod(
                module.ImportReference(
                    _reused.Methods.Single(own => own.Name == "Take"))) { GenericArguments = { ((MethodReference)creation.Operand).DeclaringType } };
        creation.Previous.OpCode = OpCodes.Nop;
        (creation.OpCode, creation.Operand) = (OpCodes.Call, take);
    }

    private void ShareWaits(MethodDefinition moveNext)
    {
        foreach (var step in moveNext.Body.Instructions)
        {
            // Only an instruction directly before the store into the current value is looked at;
            // the last one has no Next.
            if (step.Next?.OpCode != OpCodes.Stfld || step.Next.Operand is not FieldReference { Name: "<>2__current" }) continue;
            // A method of Wait gives way to its namesake in WaitAtOnce, and a boxed value to the
            // Wait.For that takes its type. With no match the code stays as it was.
            var shared = step.Operand switch
            {
                MethodReference made when made.DeclaringType.FullName == _wait.FullName => _waitAtOnce.Methods.FirstOrDefault(own => own.Name == made.Name),
                TypeReference handle when step.OpCode == OpCodes.Box =>
                    _wait.Methods.FirstOrDefault(own => own.Name == "For" && own.Parameters[0].ParameterType.FullName == handle.FullName),
                _ => null,
            };
            if (shared != null) (step.OpCode, step.Operand) = (OpCodes.Call, module.ImportReference(shared));
        }
    }
}
